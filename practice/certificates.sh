#!/bin/sh
# Makes the practice authority, once: certificates.sh FOLDER
#   ca.pem, ca.key                  the authority; its certificate becomes the app's CA file
#   localhost.pem, localhost.key    a server that it vouches for
#   stranger.pem, stranger.key      a server that it has never seen
set -eu
folder=$1
[ ! -e "$folder/ca.pem" ] || exit 0
mkdir -p "$(dirname "$folder")"
made=$(mktemp -d "$folder.XXXXXX")
trap 'rm -rf "$made"' EXIT
cd "$made"

key() { openssl ecparam -name prime256v1 -genkey -noout -out "$1.key"; }
names='subjectAltName=DNS:localhost,IP:127.0.0.1'

key ca
openssl req -x509 -new -key ca.key -days 7300 -subj '/CN=Practice authority' -out ca.pem
key localhost
printf '%s\n' "$names" 'extendedKeyUsage=serverAuth' > extensions
openssl req -new -key localhost.key -subj /CN=localhost -out request
openssl x509 -req -in request -CA ca.pem -CAkey ca.key -set_serial 1 -days 7300 -extfile extensions \
    -out localhost.pem 2> /dev/null
key stranger
openssl req -x509 -new -key stranger.key -days 7300 -subj /CN=localhost -addext "$names" -out stranger.pem
rm request extensions

chmod 755 "$made"
# Another build may have been faster; then its certificates stay.
mv -T "$made" "$folder" 2> /dev/null || [ -e "$folder/ca.pem" ]
